using Engine;

namespace Varrow;

/// <summary>Fills a template with two texts.</summary>
public sealed class Formatter : ATextFormatter
{
    [Authored] private string _template = "{0}";
    [Authored] private string _param1 = "";
    [Authored] private string _param2 = "";

    /// <summary>Takes the texts at {0} and {1}.</summary>
    public string Template { get => _template; set => Change(ref _template, value); }

    public string Param1 { get => _param1; set => Change(ref _param1, value); }

    public string Param2 { get => _param2; set => Change(ref _param2, value); }

    public override string Text => string.Format(_template, _param1, _param2);

    public override void Format()
    {
        string text = Text;
        if (text.Length == 0 || text != target?.GetValue() as string) Write(text);
    }
}
