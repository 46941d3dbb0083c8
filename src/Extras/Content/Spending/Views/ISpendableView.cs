namespace GameFrameworkV1;

/// <summary>Shows anything that can be paid with.</summary>
public sealed class ISpendableView : ISpendableView<ISpendable>;
