namespace GameFrameworkV1;

/// <summary>Authored: says which calculator is wanted.</summary>
public interface ICalculatorCreator
{
    ICalculator? CreateCalculator(IContentFunctioningContext context, ICalculatorCreationParams? creationParams);
}

/// <summary>What a creator may need to know of the place that the calculator is for.</summary>
public interface ICalculatorCreationParams;
