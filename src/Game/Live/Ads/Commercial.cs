using Engine;

/// <summary>A film that praises something, and says what the player gets for watching. Nothing but its last button closes it.</summary>
public sealed class Commercial : SceneComponent, IClick
{
    private const float MusicShare = 1 / 3f;

    [Needed] public UiLabel gives = null!;

    [Needed] public UiImage prize = null!;

    /// <summary>The last button. It shows when the film is over.</summary>
    [Needed] public SceneObject wayOut = null!;

    public event Action? Over;

    /// <summary>The player has pressed what is praised, to know more of it.</summary>
    public event Action? Clicked;

    /// <summary>Ends the film. Only the first tap counts.</summary>
    public void End()
    {
        Action? over = Over;
        Over = null;
        over?.Invoke();
    }

    public void OnClick(PointerEvent e) => Clicked?.Invoke();

    /// <summary>The back key presses the last button.</summary>
    internal void Leave()
    {
        if (wayOut.ActiveInScene) End();
    }

    protected override void OnEnabled() => SoundManager.Instance?.RequestMusicVolume(this, MusicShare);

    protected override void OnDisabled() => SoundManager.Instance?.ReleaseMusicVolume(this);
}

/// <summary>Authored: all films, and what is shown for what they bring.</summary>
public sealed class Commercials : AuthoredAsset
{
    public List<DeferredAsset<SceneObject>> films = [];

    public List<Prize> prizes = [];

    public sealed class Prize
    {
        public Mediation.RewardType reward;

        [Needed] public Sprite picture = null!;
    }
}
