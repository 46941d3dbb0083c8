using Engine;

namespace OstrelExtra;

/// <summary>Writes one or more values into the text beside it, be it in the interface or in the world.</summary>
public sealed class BigTextSetter : SceneComponent
{
    /// <summary>Stands in for the values while there are none.</summary>
    public string defaultStr = "";

    /// <summary>Square brackets count as braces.</summary>
    public bool replaceBracket;

    private object?[] _datas = [];
    private SceneComponent? _targetComponent;

    /// <summary>What shows the text; null if there is nothing.</summary>
    public SceneComponent? TargetComponent =>
        _targetComponent.OrNull() ?? (_targetComponent = (SceneComponent?)Get<UiLabel>() ?? Get<WorldLabel>());

    /// <summary>{0}, {1} and so on stand for the values.</summary>
    [field: Authored] public string Format
    {
        get;
        set
        {
            field = value;
            Set();
        }
    } = "";

    public object?[] Datas { get => _datas; set => SetData(value); }

    /// <summary>The first value; setting it leaves no others.</summary>
    public object? Data { get => _datas.FirstOrDefault(); set => SetData(value); }

    public void SetData(params object?[] values)
    {
        _datas = values;
        Set();
    }

    /// <summary>Shows the values anew.</summary>
    public void Set()
    {
        string format = replaceBracket ? Format.Replace('[', '{').Replace(']', '}') : Format;
        if (_datas.Length > 0) DoSet(string.Format(format, _datas));
        else DoSet(defaultStr != "" ? string.Format(format, defaultStr) : format);
    }

    /// <summary>Shows a text until the next value comes.</summary>
    public void ForceText(string s) => DoSet(s);

    public void DoSet(string text)
    {
        if (TargetComponent is UiLabel label) label.Text = text;
        else if (TargetComponent is WorldLabel sign) sign.Text = text;
    }
}
