using Engine;
using KZRA.Core.MVC;

namespace Interactable;

/// <summary>Lets another view show what a reference points to.</summary>
public sealed class IDynamicObjectReferenceView_GenericBinding : View<IDynamicObjectReference>
{
    [Needed] public View? view;

    protected override void Follow(IDynamicObjectReference data, bool follow)
    {
        if (follow) data.OnTargetObjectChanged += Bind;
        else data.OnTargetObjectChanged -= Bind;
        if (follow) Bind(data);
        else view!.TearDown();
    }

    private void Bind(IDynamicObjectReference data)
    {
        object? target = data.GetTargetObject();
        if (target == null) view!.TearDown();
        else if (target != view!.GenericData) view.SetupGeneric(target);
    }
}
