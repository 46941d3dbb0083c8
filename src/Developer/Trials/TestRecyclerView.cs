/*
 * Shows one row of the recycler and gives its holder the row's height. InjectData stores the data,
 * writes the number and reports that the holder may need another size; ModifyHolder then reads the
 * height from the stored data.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.UI;

/// <summary>A row that shows its number.</summary>
public class TestRecyclerView : SceneComponent, IRecyclerView
{
    /// <summary>
    /// Used only while no data is injected.
    /// </summary>
    private const float DefaultHeight = 70;

    public ILabel? text;

    private TestRecyclerViewData? _data;

    public event Action<IRecyclerView>? OnNeedHolderChange;

    protected virtual string Format => "{0}";

    public void InjectData(object? data)
    {
        _data = (TestRecyclerViewData?)data;
        text?.Text = string.Format(Format, _data?.index);
        // Comes after _data is set, because a listener that resizes the holder at once reads the
        // height from it.
        OnNeedHolderChange?.Invoke(this);
    }

    public void UnjectData() => _data = null;

    public void JumpInHolder(RecyclerHolder holder)
    {
        Transform.SetParent(holder.Transform);
        Transform.ResetToIdentity();
        UiRect!.SetFullParent();
    }

    public void ModifyHolder(RecyclerHolder holder)
    {
        ModifyDefaultHolder(holder);
        holder.InvokePossibleVisibilityChange();
    }

    public void ModifyDefaultHolder(RecyclerHolder holder) => holder.RectTransform.SetSize(1, _data?.height ?? DefaultHeight);
}

public sealed class TestRecyclerView2 : TestRecyclerView
{
    protected override string Format => "Section {0}";
}
