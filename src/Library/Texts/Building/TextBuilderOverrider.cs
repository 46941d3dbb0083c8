using Engine;
using KZRA.Core;
using OstrelExtra.DataArchitecture;

namespace OstrelExtra;

/// <summary>Recolours the texts of all builders on its object and below that let it, for example to grey out a panel.</summary>
public sealed class TextBuilderOverrider : SceneComponent, IDataHolder
{
    [Authored] private bool _useOverrideColor;
    [Authored] private Color _overrideColor = Color.White;

    public Action<int>? OnDataChanged { get; set; }

    public IReadOnlyList<string> DataChannelLabels => [];

    public bool UseOverrideColor
    {
        get => _useOverrideColor;
        set
        {
            _useOverrideColor = value;
            InvokeChangedAndUpdateBuilders();
        }
    }

    public Color OverrideColor
    {
        get => _overrideColor;
        set
        {
            _overrideColor = value;
            InvokeChangedAndUpdateBuilders();
        }
    }

    public string ProcessText(string text) => _useOverrideColor ? ColorUtils.ColoredText(text, _overrideColor) : text;

    private void InvokeChangedAndUpdateBuilders()
    {
        this.InvokeDataChangedAll();
        foreach (TextBuilder_V1 builder in this.AutoGet<TextBuilder_V1>(GetDir.Child))
            if (builder.IsOn && builder.UseOverriders) builder.InvokeTextChanged();
    }
}
