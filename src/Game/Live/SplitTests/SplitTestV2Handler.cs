using Engine;
using GameFrameworkV1;

namespace Brackwen.SplitTestV2Feature;

/// <summary>Changes something for the players of a group.</summary>
public abstract class SplitTestV2Handler : AssetContentSaveless
{
    /// <summary>Applies the group once at every start; a change of group always.</summary>
    public bool handlingEnabled = true;

    [Needed] public SplitTestV2 splitTest = null!;

    internal void Activate()
    {
        if (handlingEnabled) DoHandle(splitTest.CurrentGroupIndex);
    }

    protected abstract void DoHandle(int currentGroupIndex);

    /// <summary>Machines, worlds and many others read their rules as they wake up. A test that fails keeps nobody from playing.</summary>
    protected override void DoInitBind()
    {
        base.DoInitBind();
        Guard.Call(this, static handler => handler.Activate());
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(splitTest.OnGroupChanged, HandleChange);
    }

    private void HandleChange(SplitTestV2 test) => DoHandle(test.CurrentGroupIndex);
}
