using Engine;
using KZRA.Core;
using OstrelExtra.DataArchitecture;

namespace OstrelExtra;

/// <summary>Recolours the texts of all builders on its object and below that let it, for example to grey out a panel.</summary>
public sealed class TextBuilderOverrider : SceneComponent, IDataHolder
{
    public Action<int>? OnDataChanged { get; set; }

    public IReadOnlyList<string> DataChannelLabels => [];

    [field: Authored] public bool UseOverrideColor
    {
        get;
        set
        {
            field = value;
            InvokeChangedAndUpdateBuilders();
        }
    }

    [field: Authored] public Color OverrideColor
    {
        get;
        set
        {
            field = value;
            InvokeChangedAndUpdateBuilders();
        }
    } = Color.White;

    public string ProcessText(string text) => UseOverrideColor ? ColorUtils.ColoredText(text, OverrideColor) : text;

    private void InvokeChangedAndUpdateBuilders()
    {
        this.InvokeDataChangedAll();
        foreach (TextBuilder_V1 builder in this.AutoGet<TextBuilder_V1>(GetDir.Child))
            if (builder.IsOn && builder.UseOverriders) builder.InvokeTextChanged();
    }
}
