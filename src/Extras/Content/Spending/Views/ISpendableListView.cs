using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <summary>Hands all parts of a price on to a list.</summary>
public sealed class ISpendableListView : View<IReadOnlyList<ISpendable>>;
