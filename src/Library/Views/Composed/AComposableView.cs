using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Common ground of views that show nodes of a tree of contents.</summary>
public abstract class AComposableView<TData> : LifeCycleView<TData>
{
    private static readonly string[] ChangeFlags = ["static", "dynamic"];

    public override IReadOnlyList<string> BindingFilters => ChangeFlags;

    public void TriggerChanged_Static() => TriggerChanged(1);

    public void TriggerChanged_Dynamic() => TriggerChanged(2);
}
