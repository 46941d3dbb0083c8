using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Runs several motions together: those of an object and all below it, or only the ones of a tag.</summary>
public sealed class MonoAnimRunner : SceneComponent
{
    /// <summary>The own object if left out.</summary>
    public SceneObject? target;

    /// <summary>If empty, only motions without a tag match.</summary>
    public string animTag = "";
    public bool includeInactive;

    public SceneObject Target => target.OrNull() ?? Object;

    public IReadOnlyList<AMonoAnim> AllAnims => Target.GetAllInChildren<AMonoAnim>(includeInactive);

    public IEnumerable<AMonoAnim> MatchingAnims => AllAnims.Where(anim => anim.IsTagged(animTag));

    /// <summary>Calls for every motion of a tag; for all without one.</summary>
    public static void Iterate(SceneObject target, string? tag, bool includeInactive, Action<AMonoAnim>? action)
    {
        foreach (AMonoAnim anim in target.GetAllInChildren<AMonoAnim>(includeInactive))
            if (string.IsNullOrEmpty(tag) || anim.IsTagged(tag)) action?.Invoke(anim);
    }

    public void Run() => ForEach(MatchingAnims, static anim => anim.Run());
    public void Pause() => ForEach(MatchingAnims, static anim => anim.Pause());
    public void Resume() => ForEach(MatchingAnims, static anim => anim.Resume());
    public void Revert() => ForEach(MatchingAnims, static anim => anim.Revert());
    public void Stop() => ForEach(MatchingAnims, static anim => anim.Stop());

    public void RunAll() => ForEach(AllAnims, static anim => anim.Run());
    public void PauseAll() => ForEach(AllAnims, static anim => anim.Pause());
    public void ResumeAll() => ForEach(AllAnims, static anim => anim.Resume());
    public void RevertAll() => ForEach(AllAnims, static anim => anim.Revert());
    public void StopAll() => ForEach(AllAnims, static anim => anim.Stop());

    private static void ForEach(IEnumerable<AMonoAnim> anims, Action<AMonoAnim> act)
    {
        foreach (AMonoAnim anim in anims) act(anim);
    }
}
