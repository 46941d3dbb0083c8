using Engine;
using Varrow;

namespace Brackwen.MachineFeature_Old;

/// <summary>Moves the part with the tag "sander" in circles, in step with the figure below this object: one for each round of its clip.</summary>
public sealed class SanderAnimate : SceneComponent
{
    public float radius = 1;

    private StateAnimator? _figure;
    private Transform? _sander;
    private Vector3 _origin;

    protected override void OnStarted()
    {
        _figure = Object.GetInChildren<StateAnimator>();
        _sander = Object.GetAllInChildren<Tag>(includeInactive: true).Find(static part => part.tag == "sander")?.Transform;
        _origin = _sander?.LocalPosition ?? default;
    }

    protected override void OnUpdate()
    {
        float angle = MathF.PI - MathF.Tau * (float)((_figure?.Current()?.Time ?? 0) % 1);
        _sander?.LocalPosition = _origin + new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * radius;
    }
}
