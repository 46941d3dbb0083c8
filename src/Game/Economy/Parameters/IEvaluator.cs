namespace Varrow.Idle;

public interface IEvaluator
{
    double Evaluate();
}
