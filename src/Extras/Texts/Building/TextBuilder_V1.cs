using Engine;
using KZRA.Core;
using OstrelExtra.DataArchitecture;
using Varrow;

namespace OstrelExtra;

/// <summary>
/// Joins the text of a label from numbered pieces. What is set while the game runs takes the place of the written piece, or
/// goes into it where that is a format. Pieces without a text are left out.
/// </summary>
public sealed partial class TextBuilder_V1 : SceneComponent, IDataHolder
{
    /// <summary>Stands between the pieces. <c>\n</c> is a line break.</summary>
    public string separator = " ";
    public List<PieceValueStatic> staticPieces = [];
    public List<PieceColor> colors = [];
    public ConfigBase config = new();

    /// <summary>Takes the new text whenever something changes.</summary>
    public DesignerEvent<string>? events;

    private readonly Dictionary<int, string> _dynamicPieces = [];
    private readonly Dictionary<int, bool> _visibility = [];
    private readonly Dictionary<int, Color> _dynamicColors = [];
    private readonly LanguageFollower _language = new();

    public Action<int>? OnDataChanged { get; set; }

    public IReadOnlyList<string> DataChannelLabels => [];

    /// <summary>Null for a hidden one.</summary>
    public string? GetPiece(int i)
    {
        if (!GetPieceVisibility(i)) return null;
        PieceValueStatic? written = staticPieces.Find(piece => piece.index == i);
        string? s = _dynamicPieces.GetValueOrDefault(i);
        if (s == null) s = AuthoredWords.Read(written?.value);
        else if (written is { useAsFormat: true }) s = string.Format(Localizer.Numbers, AuthoredWords.Read(written.value)!, s);
        return !config.skipColors && GetPieceColor(i) is { } color ? ColorUtils.ColoredText(s, color) : s;
    }

    /// <summary>Sets a piece. An empty text brings the written one back.</summary>
    public void SetDynamicPiece(int i, string? s)
    {
        if (string.IsNullOrEmpty(s)) _dynamicPieces.Remove(i);
        else _dynamicPieces[i] = s;
        InvokeTextChanged();
    }

    public bool GetPieceVisibility(int i) => _visibility.GetValueOrDefault(i, true);

    public void SetPieceVisibility(int i, bool b)
    {
        _visibility[i] = b;
        InvokeTextChanged();
    }

    public Color? GetPieceColor(int i) =>
        _dynamicColors.TryGetValue(i, out Color color) ? color : colors.Find(piece => piece.index == i)?.value;

    /// <summary>Null brings the written colour back.</summary>
    public void SetPieceColor(int i, Color? color)
    {
        if (color is { } given) _dynamicColors[i] = given;
        else _dynamicColors.Remove(i);
        InvokeTextChanged();
    }

    /// <summary>Forgets texts and visibility that were set, but not colours.</summary>
    public void ClearDynamics()
    {
        _dynamicPieces.Clear();
        _visibility.Clear();
        InvokeTextChanged();
    }

    /// <summary>All pieces in order; null where there is none.</summary>
    public IEnumerable<string?> GetFinalPieces()
    {
        int count = CountFor(_dynamicPieces.Keys);
        if (!config.countByDynamicPieces) count = Math.Max(count, CountFor(staticPieces.Select(piece => piece.index)));
        if (config.FinalCountLimit >= 0) count = Math.Min(count, config.FinalCountLimit);
        for (int i = 0; i < count; i++) yield return GetPiece(i);
    }

    public string GetFinalText()
    {
        string text = string.Join(separator.Replace(@"\n", "\n"), GetFinalPieces().Where(piece => !string.IsNullOrEmpty(piece)));
        if (config.FinalOverrideColor is { } color) text = ColorUtils.ColoredText(text, color);
        return config.useOverriders ? RequestOverridersText(text) : text;
    }

    /// <summary>Tells everyone, and writes the label if it should.</summary>
    public void InvokeTextChanged()
    {
        events?.Invoke(GetFinalText());
        this.InvokeDataChangedAll();
        if (config.autoSetText) AutoSetText();
    }

    /// <summary>Writes the label on the same object.</summary>
    public void AutoSetText()
    {
        if (Get<ILabel>() is { } label) label.Text = GetFinalText();
    }

    protected override void OnEnabled() => _language.Follow(this, InvokeTextChanged);

    private string RequestOverridersText(string text)
    {
        foreach (TextBuilderOverrider overrider in this.AutoGet<TextBuilderOverrider>(GetDir.Parent, includeInactive: true))
            text = overrider.ProcessText(text);
        return text;
    }

    private static int CountFor(IEnumerable<int> indexes) => indexes.DefaultIfEmpty(-1).Max() + 1;
}
