using GameFrameworkV1;

namespace Brackwen.ExecutingFeature;

/// <summary>Has things done when their time has come, while the game is under way.</summary>
public abstract class AssetExecutor : AssetContent
{
    /// <summary>In their order.</summary>
    public List<AbstractAssetExecutable> executables = [];

    protected override bool DoHasPersistentData => false;

    /// <summary>What was saved is there.</summary>
    protected abstract void Follow();

    protected abstract void Unfollow();

    protected void ExecuteAll()
    {
        foreach (AbstractAssetExecutable executable in executables) executable.Execute();
    }

    protected sealed override void DoBegin()
    {
        base.DoBegin();
        Follow();
    }

    protected sealed override void DoBeforeRedata()
    {
        base.DoBeforeRedata();
        Unfollow();
    }

    protected sealed override void DoAfterRedata()
    {
        base.DoAfterRedata();
        Follow();
    }

    protected sealed override void DoStop()
    {
        base.DoStop();
        Unfollow();
    }
}
