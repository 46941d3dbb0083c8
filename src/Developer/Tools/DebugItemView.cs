/*
 * Ties an item to its view: the field reads and writes the item's stored text, and a change of the
 * item refreshes the view.
 */
using KZRA.Core.MVC;

namespace OstrelExtra.Debugging;

public abstract class DebugItemView<T> : View<T> where T : DebugItem
{
    public string Label => Data?.Label ?? "";

    public string PrefValue
    {
        get => Data?.PrefValue ?? "";
        set
        {
            Data?.PrefValue = value;
        }
    }

    protected override void Follow(T data)
    {
        base.Follow(data);
        data.OnItemChanged += Refresh;
        // Otherwise the item would go on calling a view that has left it.
        EndWith(() => data.OnItemChanged -= Refresh);
    }

    private void Refresh(DebugItem item) => TriggerChangedAll();
}

public sealed class DebugItemView_Method : DebugItemView<DebugItem_Method>
{
    public string Hint => string.Join(", ", Data?.Parameters.Select(static parameter => parameter.Name) ?? []);

    /// <summary>
    /// Takes the item's PrefValue, not the view's: null means no arguments, but "" would count as
    /// one empty argument.
    /// </summary>
    public void OnPressed() => Data?.InvokeMethod(Data.PrefValue);
}
