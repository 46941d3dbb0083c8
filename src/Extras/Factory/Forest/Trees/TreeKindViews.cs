using KZRA.Core.MVC;
using OstrelExtra.Composition;

namespace BrackwenTreeSystem;

/// <summary>Shows the kind with an amount beside it, which whoever shows it sets first.</summary>
public sealed class TreeKindView_WithAmount : ATreeKindView
{
    public double Amount { get; set; }
}

public sealed class TreeKindPropsView : View<TreeKindProps>
{
    public PropCSO? HPProp => Data?.HPProp;

    public PropCSO? ChopGoldProp => Data?.ChopGoldProp;

    public PropCSO? GrowTimeProp => Data?.GrowTimeProp;

    public PropCSO? LogValueProp => Data?.LogValueProp;

    public IReadOnlyList<PropCSO>? OtherProps => Data?.OtherProps;
}
