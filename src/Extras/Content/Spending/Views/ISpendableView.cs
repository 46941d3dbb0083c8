namespace GameFrameworkV1;

/// <summary>For anything that can be paid with.</summary>
public sealed class ISpendableView : ISpendableView<ISpendable>;
