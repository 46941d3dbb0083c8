namespace GameFrameworkV1;

/// <summary>Says what something costs.</summary>
public interface ISpendablesProducer
{
    void FillSpendableList(IContentFunctioningContext context, ICollection<ISpendable> list);
}
