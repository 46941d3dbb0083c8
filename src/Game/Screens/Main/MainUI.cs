using Engine;

/// <summary>What surrounds the world on the main screen. Whoever needs the room asks for it; the header mostly stays, with the money.</summary>
public sealed class MainUI : SceneComponent
{
    private const Layers ExceptHeader = Layers.TOP | Layers.LEFT | Layers.RIGHT | Layers.BOTTOM;

    [Needed] public MainUILayer header = null!, top = null!, left = null!, right = null!, bottom = null!;

    /// <summary>Callers that need the room of the main screen now.</summary>
    private readonly List<int> _whoCalledMeLastTime = [];

    /// <summary>Above 0 while all but the header show.</summary>
    private int _exceptHeaderState = 1;

    private bool _allState = true;

    [Flags]
    public enum Layers
    {
        HEADER = 1,
        TOP = 2,
        LEFT = 4,
        RIGHT = 8,
        BOTTOM = 16,
        ALL = 32,
    }

    public bool AllState
    {
        get => _allState;
        set
        {
            _allState = value;
            ToggleLayers(Layers.ALL, value);
        }
    }

    /// <summary>Every false needs a true before the layers come back.</summary>
    public bool ExceptHeaderState
    {
        get => _exceptHeaderState > 0;
        set
        {
            _exceptHeaderState += value ? 1 : -1;
            ToggleLayers(ExceptHeader, ExceptHeaderState);
        }
    }

    /// <param name="id">Identifies the caller that needs the room. Each caller counts once.</param>
    public void ToggleHideAllExceptHeader(int id)
    {
        if (_whoCalledMeLastTime.Contains(id)) return;
        _whoCalledMeLastTime.Add(id);
        ExceptHeaderState = false;
    }

    /// <summary>The layers come back when nobody else needs the room.</summary>
    public void ToggleShowAllExceptHeader(int id)
    {
        if (_whoCalledMeLastTime.Remove(id)) ExceptHeaderState = true;
        if (ExceptHeaderState) _whoCalledMeLastTime.Clear();
    }

    public void ToggleLayers(Layers layers, bool state)
    {
        Toggle(Layers.HEADER, header);
        Toggle(Layers.TOP, top);
        Toggle(Layers.LEFT, left);
        Toggle(Layers.RIGHT, right);
        Toggle(Layers.BOTTOM, bottom);

        void Toggle(Layers flag, MainUILayer layer)
        {
            if ((layers & (flag | Layers.ALL)) != 0) Toogle(layer, state);
        }
    }

    public void Toogle(MainUILayer layer, bool state)
    {
        if (state) layer.Show();
        else layer.HideToSafePlace();
    }
}
