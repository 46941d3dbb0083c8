namespace Engine;

/// <summary>Which keys are down, and what they do to whatever has the focus.</summary>
internal sealed class Keyboard
{
    private readonly HashSet<Key> _down = [], _wentDown = [], _wentUp = [];

    public bool IsDown(Key key) => _down.Contains(key);
    public bool WentDown(Key key) => _wentDown.Contains(key);
    public bool WentUp(Key key) => _wentUp.Contains(key);

    public void BeginFrame()
    {
        _wentDown.Clear();
        _wentUp.Clear();
    }

    public void Press(Key key)
    {
        bool isRepeat = !_down.Add(key);
        if (!isRepeat) _wentDown.Add(key);
        if (key is not (Key.Enter or Key.Escape)) Type(new(key, ""));
        else if (isRepeat) return;
        else if (key == Key.Enter) Handlers.Call<ISubmit, int>(Handlers.Find<ISubmit>(Input.Focus), 0, static (h, _) => h.OnSubmit());
        else Handlers.Call<ICancel, int>(Handlers.Find<ICancel>(Input.Focus), 0, static (h, _) => h.OnCancel());
    }

    public void Lift(Key key)
    {
        if (_down.Remove(key)) _wentUp.Add(key);
    }

    public void Type(KeyStroke stroke) =>
        Handlers.Call<ITyping, KeyStroke>(Handlers.Find<ITyping>(Input.Focus), stroke, static (h, s) => h.OnTyped(s));
}
