using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Composition;

namespace Brackwen.RVOfferFeature;

/// <summary>What comes to the yard by itself while a flag is set: it arrives, waits and leaves, a state each.</summary>
public sealed class RVOfferArrival : View<BoolCSO>
{
    [Needed] public SceneObject body = null!;
    [Needed] public StateAnimator animator = null!;

    private static readonly NameHash Arrive = "arrive", Wait = "wait", Leave = "leave";

    protected override void Follow(BoolCSO data)
    {
        body.Active = data.Value;
        Listen(data, ComeOrGo);
    }

    protected override void OnUpdate()
    {
        if (animator.Current() is not { Time: >= 1 } state) return;
        if (state.Name == Arrive) animator.Play(Wait);
        else if (state.Name == Leave) body.Active = false;
    }

    private void ComeOrGo()
    {
        if (Data!.Value) body.Active = true;
        if (body.Active) animator.Play(Data.Value ? Arrive : Leave, startAt: 0);
    }
}
