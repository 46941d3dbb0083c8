using Engine;
using KZRA.Core.MVC;

namespace Interactable;

/// <summary>Lets another view show what a reference points to.</summary>
public sealed class IDynamicObjectReferenceView_GenericBinding : View<IDynamicObjectReference>
{
    [Needed] public View view = null!;

    protected override void Follow(IDynamicObjectReference data)
    {
        EndWith(view.TearDown);
        Listen(data.OnTargetObjectChanged, Bind);
        Bind(data);
    }

    private void Bind(IDynamicObjectReference data)
    {
        object? target = data.GetTargetObject();
        if (target == null) view.TearDown();
        else if (target != view.GenericData) view.SetupGeneric(target);
    }
}
