using System.Globalization;
using Engine;
using OstrelExtra.DataArchitecture;

namespace OstrelExtra;

/// <summary>Puts one text into another.</summary>
public sealed class TextTransformer : SceneComponent, IDataHolder
{
    [Authored] private string _content = "ABC";
    [Authored] private string _format = "<color=red>{0}</color>";

    public Action<int>? OnDataChanged { get; set; }

    public IReadOnlyList<string> DataChannelLabels => [];

    public string Content
    {
        get => _content;
        set
        {
            _content = value;
            this.InvokeDataChangedAll();
        }
    }

    /// <summary>The content stands at {0}.</summary>
    public string Format
    {
        get => _format;
        set
        {
            _format = value;
            this.InvokeDataChangedAll();
        }
    }

    public string Result => string.Format(CultureInfo.CurrentCulture, _format, _content);
}
