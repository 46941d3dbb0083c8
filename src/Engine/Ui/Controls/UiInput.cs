namespace Engine;

public enum TextKind { Any, WholeNumber, Number, Email, Password }

/// <summary>A line that the player can write in while it has the focus.</summary>
public sealed class UiInput : UiControl, IClick, IDrag, ISubmit, ICancel
{
    [Authored] private string _text = "";
    [Authored] private int _maxLength;
    [Authored] private TextKind _kind;
    [Authored] private UiLabel? _label;
    [Authored] private UiLabel? _hint;
    [Authored] private UiRect? _caretMark;
    [Authored] private DesignerEvent<string> _changed = new();
    [Authored] private DesignerEvent<string> _submitted = new();
    [Authored] private DesignerEvent<string> _ended = new();

    [DeclaredOnly]
    public string Text { get => _text; set => _text = value; }

    /// <summary>0 is any length.</summary>
    public int MaxLength { get => _maxLength; set => _maxLength = value; }

    /// <summary>What can be written; nothing else is taken.</summary>
    public TextKind Kind { get => _kind; set => _kind = value; }

    public UiLabel? Label { get => _label; set => _label = value; }

    /// <summary>Visible while nothing is written.</summary>
    public UiLabel? Hint { get => _hint; set => _hint = value; }

    /// <summary>A thin line that stands where the next letter goes.</summary>
    public UiRect? CaretMark { get => _caretMark; set => _caretMark = value; }

    /// <summary>On every letter.</summary>
    public DesignerEvent<string> Changed => _changed;

    /// <summary>On Enter.</summary>
    public DesignerEvent<string> Submitted => _submitted;

    /// <summary>When it loses the focus, however that comes.</summary>
    public DesignerEvent<string> Ended => _ended;

    [DeclaredOnly]
    public bool IsFocused => false;

    /// <summary>Before how many letters the next one goes.</summary>
    [DeclaredOnly]
    public int Caret { get; set; }

    /// <summary>Raises no event.</summary>
    [DeclaredOnly]
    public void SetQuietly(string text) { }

    [DeclaredOnly]
    public void OnClick(PointerEvent e) { }

    [DeclaredOnly]
    public void OnDrag(PointerEvent e) { }

    [DeclaredOnly]
    public void OnSubmit() { }

    [DeclaredOnly]
    public void OnCancel() { }
}
