using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>A part of a machine that turns about its own axes.</summary>
public sealed class TurningPart(Transform part)
{
    private readonly Quaternion _home = part.LocalRotation;

    public Transform Transform => part;

    /// <param name="x">Degrees from its first place, as the others.</param>
    public void Turn(float x, float y = 0, float z = 0) => part.LocalRotation = _home * Quaternion.Euler(x, y, z);
}
