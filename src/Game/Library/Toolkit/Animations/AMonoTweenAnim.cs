using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>A motion made of tweens.</summary>
[DeclaredOnly]
public abstract class AMonoTweenAnim : AMonoAnim;
