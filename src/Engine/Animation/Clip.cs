namespace Engine;

/// <summary>Movements of an object's joints, and calls at certain moments.</summary>
public sealed class Clip : AuthoredAsset
{
    /// <summary>In seconds.</summary>
    public float Length = 1;
    public bool Loop;
    public List<ClipTrack> Tracks = [];
    public List<ClipEvent> Events = [];

    /// <summary>Poses an object as the clip shows it at a time, in seconds; raises no events.</summary>
    [DeclaredOnly]
    public void Show(SceneObject on, float time) { }
}

/// <summary>What a track moves, always within the parent.</summary>
public enum TrackField { Position, Rotation, Scale }

/// <summary>One movement of one joint.</summary>
public sealed class ClipTrack
{
    /// <summary>The joint, as <c>body/arm</c>; empty for the object itself.</summary>
    public string At = "";
    public TrackField Field;
    public List<TrackKey> Keys = [];
}

/// <summary>A value at a time; rotations are angles in degrees.</summary>
public record struct TrackKey(float Time, Vector3 Value);

/// <summary>Calls a method on the components of the animator's object whenever the clip passes a moment.</summary>
public sealed class ClipEvent
{
    /// <summary>In seconds.</summary>
    public float At;
    /// <summary>The method's name. It takes nothing, a whole number, a number, a text or an object.</summary>
    public string Call = "";
    public string Value = "";
    /// <summary>Handed over instead of <see cref="Value"/> where the method takes an object.</summary>
    public EngineObject? Thing;
}
