using System.Globalization;
using Engine;
using OstrelExtra.DataArchitecture;

namespace OstrelExtra;

/// <summary>Puts one text into another.</summary>
public sealed class TextTransformer : SceneComponent, IDataHolder
{
    public Action<int>? OnDataChanged { get; set; }

    public IReadOnlyList<string> DataChannelLabels => [];

    [field: Authored] public string Content
    {
        get;
        set
        {
            field = value;
            this.InvokeDataChangedAll();
        }
    } = "ABC";

    /// <summary>The content stands at {0}.</summary>
    [field: Authored] public string Format
    {
        get;
        set
        {
            field = value;
            this.InvokeDataChangedAll();
        }
    } = "<color=red>{0}</color>";

    public string Result => string.Format(CultureInfo.CurrentCulture, Format, Content);
}
