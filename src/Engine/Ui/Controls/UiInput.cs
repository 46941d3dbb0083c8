namespace Engine;

/// <summary>A line that the player can write in while it has the focus.</summary>
public sealed class UiInput : UiControl, IClick, ISubmit, ICancel, ITyping, IFocus
{
    private const double BlinkSeconds = 0.5;
    private const float CaretWidth = 4;

    [Authored] private string _text = "";
    [Authored] private int _maxLength;
    [Authored] private UiLabel? _label;
    [Authored] private SceneObject? _hint;
    [Authored] private UiRect? _caretMark;
    [Authored] private DesignerEvent<string> _changed = new();
    [Authored] private DesignerEvent<string> _submitted = new();
    [Authored] private DesignerEvent<string> _ended = new();

    private readonly LineEditor _line = new();
    private string _textBefore = "";
    private double _blinkStart;

    public string Text
    {
        get => _text;
        set
        {
            string former = _text;
            SetQuietly(value);
            if (_text != former) Raise(_changed, _text);
        }
    }

    /// <summary>0 is any length.</summary>
    public int MaxLength { get => _maxLength; set => _maxLength = value; }

    /// <summary>Shows the text as it is written, tags included.</summary>
    public UiLabel? Label
    {
        get => _label;
        set
        {
            _label = value;
            ShowText();
        }
    }

    /// <summary>Visible while nothing is written.</summary>
    public SceneObject? Hint { get => _hint; set => _hint = value; }

    /// <summary>A line in the label's parent that stands where the next letter goes, and grows behind selected ones.</summary>
    public UiRect? CaretMark { get => _caretMark; set => _caretMark = value; }

    /// <summary>Raised on every change of the text.</summary>
    public DesignerEvent<string> Changed => _changed;

    /// <summary>Raised when the player presses Enter.</summary>
    public DesignerEvent<string> Submitted => _submitted;

    /// <summary>When the player is done, however that comes.</summary>
    public DesignerEvent<string> Ended => _ended;

    public bool IsWriting { get; private set; }

    /// <summary>Raises no event.</summary>
    public void SetQuietly(string text)
    {
        _text = text ?? "";
        if (_line.Text != _text) _line.Text = _text;
        ShowText();
    }

    public void OnFocusGained()
    {
        if (!CanInteract) return;
        IsWriting = true;
        _textBefore = _text;
        _line.MoveTo(_text.Length);
        _blinkStart = FrameTime.RealSeconds;
    }

    public void OnFocusLost()
    {
        if (!IsWriting) return;
        IsWriting = false;
        ShowCaret();
        _ended.Invoke(_text);
    }

    public void OnClick(PointerEvent e)
    {
        if (IsWriting && _label.Exists()) _line.MoveTo(PlaceAt(_label.ToLetters(_label.UiRect!.PointFromScreen(e.Position)).X - _label.TextCorner.X));
    }

    public void OnSubmit()
    {
        if (!IsWriting) return;
        _submitted.Invoke(_text);
        // A listener may have chosen the next field.
        if (Input.Focus == Object) Input.Focus = null;
    }

    /// <summary>Takes back what was written since the field got the focus.</summary>
    public void OnCancel()
    {
        if (!IsWriting) return;
        Text = _textBefore;
        Input.Focus = null;
    }

    public void OnTyped(KeyStroke stroke)
    {
        if (!IsWriting) return;
        if (stroke.Text != "") _line.Write(stroke.Text, _maxLength);
        else if (Input.IsDown(Key.Control) || Input.IsDown(Key.Command)) UseShortcut(stroke.Key);
        else UseKey(stroke.Key, select: Input.IsDown(Key.Shift));
        _blinkStart = FrameTime.RealSeconds;
        Text = _line.Text;
    }

    private void UseKey(Key key, bool select)
    {
        switch (key)
        {
            case Key.Left: _line.MoveLeft(select); break;
            case Key.Right: _line.MoveRight(select); break;
            case Key.Home: _line.MoveTo(0, select); break;
            case Key.End: _line.MoveTo(_text.Length, select); break;
            case Key.Backspace: _line.EraseBack(); break;
            case Key.Delete: _line.EraseAhead(); break;
        }
    }

    private void UseShortcut(Key key)
    {
        if (key == Key.A) _line.SelectAll();
        if (key is Key.C or Key.X && _line.Selected != "") Device.Clipboard = _line.Selected;
        if (key == Key.X) _line.Write("", _maxLength);
        if (key == Key.V) _line.Write(Device.Clipboard, _maxLength);
    }

    protected internal override void OnCreated() => SetQuietly(_text);

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        if (Input.Focus == Object) Input.Focus = null;
        // Nobody tells a component that is off.
        OnFocusLost();
    }

    protected internal override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (IsWriting) ShowCaret();
    }

    private void ShowText()
    {
        if (_label.Exists()) (_label.Plain, _label.Text) = (true, _text);
        if (_hint.Exists()) _hint.Active = _text == "";
    }

    private void ShowCaret()
    {
        if (!_caretMark.Exists() || !_label.Exists()) return;
        bool selects = _line.Start < _line.End;
        _caretMark.Object.Active = IsWriting && (selects || (FrameTime.RealSeconds - _blinkStart) % (2 * BlinkSeconds) < BlinkSeconds);
        if (!IsWriting) return;
        float start = _label.Reach(_line.Start), width = selects ? _label.Reach(_line.End) - start : CaretWidth;
        _caretMark.SetSize(0, width);
        Vector2 middle = new(_label.TextCorner.X + start + width * _caretMark.Pivot.X, _label.UiRect!.Rect.Center.Y);
        _caretMark.Position = _label.Transform.PointToWorld(_label.ToLetters(middle));
    }

    /// <summary>The place between two letters that is nearest to a distance from the line's beginning.</summary>
    private int PlaceAt(float distance)
    {
        int place = 0;
        while (place < _text.Length)
        {
            int next = _line.After(place);
            if (_label!.Reach(place) + _label.Reach(next) >= distance * 2) break;
            place = next;
        }
        return place;
    }
}
