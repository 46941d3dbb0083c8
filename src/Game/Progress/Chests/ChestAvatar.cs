using Engine;
using Varrow.Scripts.SoundManager;

/// <summary>The chest that the player watches.</summary>
public abstract class BaseChestAvatar : SceneComponent
{
    public abstract void AnimateFallDown(Action onComplete);

    /// <summary>Opens the chest for the next reward. Called once for each.</summary>
    public abstract void AnimateOpenFirst(Action onComplete);
}

/// <summary>A chest whose lid stays on it. Its clips say when it has landed and when it is open.</summary>
public sealed class ChestAvatarWithLidAttached : BaseChestAvatar
{
    private static readonly NameHash Fall = "fall", Strain = "strain", Open = "open";

    [Needed] public StateAnimator animator = null!;
    [Needed] public AnimationClipEventTeller told = null!;

    /// <summary>Dust where it lands, and what escapes while it is closed.</summary>
    public ParticleEffect? dust, glow;

    private Action? _onOpened;

    public override void AnimateFallDown(Action onComplete)
    {
        animator.Play(Fall, startAt: 0);
        float fallTime = animator.Current() is { State.Clip: { } clip } ? clip.Length : 0;
        this.Delay(fallTime, () =>
        {
            animator.Play(Strain);
            glow?.Play();
            onComplete();
        });
    }

    public override void AnimateOpenFirst(Action onComplete)
    {
        _onOpened = onComplete;
        animator.Play(Open, startAt: 0);
    }

    protected override void OnCreated() => told.StringTold += OnClipTold;

    private void OnClipTold(string what)
    {
        if (what == "land")
        {
            dust?.Play();
            SoundManager.Play(AudioClipLocatorEnum.StoragePush);
        }
        else if (what == "open")
        {
            SoundManager.Play(AudioClipLocatorEnum.StoragePop);
            (Action? onOpened, _onOpened) = (_onOpened, null);
            onOpened?.Invoke();
        }
    }
}
