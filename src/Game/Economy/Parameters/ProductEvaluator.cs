namespace Varrow.Idle;

public class ProductEvaluator(string name = "") : AbstractEvaluator(name)
{
    public override string LongDescription => Describe("Product");

    protected override double Evaluate(List<IParameter> members, double last)
    {
        double product = 1;
        foreach (IParameter member in members) product *= member.Value;
        return product;
    }
}
