using System.Text;
using Engine;
using KZRA.Core.Poolings;
using Varrow;

namespace KZRA.Core;

/// <summary>
/// Composes the text of a label from numbered parts, each with a format, a colour and alterations of its own. It writes
/// whenever the result changes, and announces that as a flag trigger.
/// </summary>
public sealed partial class TextBuilder_V2 : SceneComponent, IFlagTrigger
{
    private const int DynamicFlag = 2;
    private static readonly string[] Labels = ["static", "dynamic"];

    /// <summary>The label to write; the one on the same object if left out.</summary>
    public ILabel? text;
    public BuilderConfig config = new();
    public List<PartConfig> parts = [new()];

    /// <summary>Stands between the parts that are shown.</summary>
    public TextConfig separator = new() { text = " " };

    /// <summary>Applied to the joined text.</summary>
    public TextConfig final = new() { text = "" };

    private readonly LanguageFollower _language = new();
    private Texter?[]? _parts;
    private Texter? _separator, _final;
    private FlagTriggerActions? _flagActions;

    public IReadOnlyList<string> FlagLabels => Labels;

    /// <summary>What was written last; null before.</summary>
    public string? FinalText => _final?.GetOutputText();

    private Texter?[] Parts => _parts ??= MakeParts();

    /// <summary>Null where no part is configured.</summary>
    public Texter? GetPartTexter(int i) => config.safeMode && (i < 0 || i >= Parts.Length) ? null : Parts[i];

    public Texter GetSeparatorTexter() => _separator ??= new(this, separator);

    public Texter GetFinalTexter() => _final ??= new(this, final);

    public void SetPartTextSafe(int partIndex, string? s) => Parts.TryGet(partIndex)?.SetText(s);

    /// <summary>Needed only if <see cref="BuilderConfig.manualBuild"/> is set.</summary>
    public void Rebuild() => GetFinalTexter().SetText(CalculatePartsText());

    public string CalculatePartsText() => CalculatePartsText(Parts, GetSeparatorTexter());

    public static string CalculatePartsText(IReadOnlyList<Texter?> aparts, Texter asep)
    {
        StringBuilder joined = StringBuilderPool.Get();
        bool isFirst = true;
        for (int i = 0; i < aparts.Count; i++)
        {
            if (aparts[i] is not { IsHidden: false } part) continue;
            if (!isFirst) joined.Append(asep.GetOutputText());
            joined.Append(part.GetOutputText());
            isFirst = false;
        }
        string result = joined.ToString();
        StringBuilderPool.Release(joined);
        return result;
    }

    public void DoTriggerFlag(int i) => _flagActions?.Invoke(this, i);

    public void RegisterTriggerAction(FlagTriggerAction action, bool register) =>
        _flagActions = register ? _flagActions + action : _flagActions - action;

    protected override void OnEnabled() => _language.Follow(this, OnLanguageChanged);

    /// <summary>What nobody has asked for yet stays as it is.</summary>
    private void OnLanguageChanged()
    {
        foreach (Texter? texter in (Texter?[])[.. _parts ?? [], _separator, _final]) texter?.DoOutputDirty();
    }

    private Texter?[] MakeParts()
    {
        Texter?[] made = new Texter?[parts.Count == 0 ? 0 : parts.Max(part => part.index) + 1];
        foreach (PartConfig part in parts) made[part.index] = new(this, part);
        return made;
    }

    private void OnTexterChanged(Texter texter)
    {
        if (texter == _final) ApplyText(texter.GetOutputText());
        else if (!config.manualBuild) Rebuild();
    }

    private void ApplyText(string? textValue)
    {
        DoTriggerFlag(DynamicFlag);
        if ((text.OrNull() ?? Get<ILabel>()) is { } label) label.Text = textValue ?? "";
    }
}
