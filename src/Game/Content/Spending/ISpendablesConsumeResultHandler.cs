namespace GameFrameworkV1;

public interface ISpendablesConsumeResultHandler
{
    void HandleSpendResult(ISpendablesConsumer consumer, SpendablesConsumeResult result);
}
