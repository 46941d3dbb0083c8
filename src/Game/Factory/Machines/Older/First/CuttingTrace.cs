using Brackwen.PackageFeature;
using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>
/// The line that a saw leaves on a log, which lies along z around this object. It grows behind the blade on both sides, and goes on over the ends.
/// </summary>
public sealed class CuttingTrace : SceneComponent
{
    /// <summary>How near to the end of the log the blade is through.</summary>
    private const float Slack = 0.05f;

    [Needed] public SceneLine line = null!;

    private Vector3 _size;
    private float? _start;

    public static Color GetPackageCuttingTraceColor(IPackage2 package) =>
        package.GetPackageVisual() is { ExtraColors: [_, _, Color color, ..] } ? color * 0.7f : Color.Red;

    /// <summary>A new cut begins, at the end of the log where the blade shows up first.</summary>
    public void OnReady(IPackage2 package)
    {
        Clear();
        _size = package.Size;
        line.StartColor = line.EndColor = GetPackageCuttingTraceColor(package);
    }

    /// <param name="blade">Where it is in the world.</param>
    public void OnProgress(Vector3 blade)
    {
        Vector3 at = Transform.PointFromWorld(blade);
        _start ??= at.Z < 0 ? -_size.Z / 2 : _size.Z / 2;
        (float side, float start, float end) = (_size.X / 2, _start.Value, Math.Clamp(at.Z, -_size.Z / 2, _size.Z / 2));
        Vector3[] around = [new(side, at.Y, end), new(side, at.Y, start), new(-side, at.Y, start), new(-side, at.Y, end)];
        line.Points = Math.Abs(end + start) < Slack ? [.. around, around[0]] : around;
    }

    public void Clear() => (line.Points, _start) = ([], null);
}
