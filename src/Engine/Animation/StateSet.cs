namespace Engine;

/// <summary>The states of a <see cref="StateAnimator"/>; each layer starts with its first one.</summary>
public sealed class StateSet : AuthoredAsset
{
    public List<State> States = [];
}

/// <summary>A clip under a name.</summary>
public sealed class State
{
    /// <summary>If left out, the clip's name.</summary>
    public string Name = "";
    public Clip? Clip;
    public int Layer;
    public float Speed = 1;
    /// <summary>The parameter that multiplies the speed.</summary>
    public string SpeedBy = "";
    /// <summary>The parameter that sets where in the clip the state stands, 0 to 1, in place of time.</summary>
    public string TimeBy = "";
    /// <summary>The parameter that says how far into the clip the state begins, 0 to 1.</summary>
    public string OffsetBy = "";
}
