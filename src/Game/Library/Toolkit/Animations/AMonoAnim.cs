using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>A small motion of an object that can run, stop and return to where it began.</summary>
[DeclaredOnly]
public abstract class AMonoAnim : SceneComponent;
