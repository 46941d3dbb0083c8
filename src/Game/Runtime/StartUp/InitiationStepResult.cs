public sealed class InitiationStepResult(string resultString)
{
    public static readonly InitiationStepResult Success = new(nameof(Success));
    public static readonly InitiationStepResult Skip = new(nameof(Skip));
    public static readonly InitiationStepResult AccountDeleted = new(nameof(AccountDeleted));

    public string ResultString => resultString;
}
