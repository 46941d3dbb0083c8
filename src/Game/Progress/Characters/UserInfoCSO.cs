using Engine;
using OstrelExtra.Composition;

/// <summary>How other players see this one.</summary>
[DeclaredOnly]
public sealed class UserInfoCSO : ComposedSO;
