namespace GameFrameworkV1;

/// <summary>Makes a number of a number, and tells when it would make another.</summary>
public interface ICalculator : IReactive
{
    event Action OnCalculatorChanged;

    event Action IReactive.OnValueChanged
    {
        add => OnCalculatorChanged += value;
        remove => OnCalculatorChanged -= value;
    }

    double Calculate(double x);
}

/// <summary>Authored: says which calculator is wanted.</summary>
public interface ICalculatorCreator
{
    ICalculator? CreateCalculator(IContentFunctioningContext context, ICalculatorCreationParams? creationParams);
}

/// <summary>What a creator may need to know of the place that the calculator is for.</summary>
public interface ICalculatorCreationParams;
