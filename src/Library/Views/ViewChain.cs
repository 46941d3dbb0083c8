using Engine;
using KZRA.Core.Reflection;

namespace KZRA.Core.MVC;

/// <summary>Hands something that a view can see on to another view.</summary>
public sealed class ViewChain
{
    /// <summary>The way from the view to the data, such as <c>Data.Orders</c>.</summary>
    public string dataPath = "";

    public IView? target;

    /// <summary>The kinds of change after which it is handed on anew.</summary>
    public int? refreshFlag;

    public Modes? mode;

    [Flags]
    public enum Modes
    {
        /// <summary>Where there is nothing to show, the target is torn down instead.</summary>
        SkipIfNull = 1,
        SkipLoopCheck = 2,
    }

    public void ChainSetup(View root)
    {
        if (!CheckNotInfiniteLoop(root) || !target.Exists()) return;
        object? data = ReflectionChain.GetOrCreate(root, dataPath).GetFinalValue(root);
        if (data == null && Has(Modes.SkipIfNull)) target.TearDown();
        else target.SetupGeneric(data);
    }

    public void ChainTearDown(View root)
    {
        if (CheckNotInfiniteLoop(root) && target.Exists()) target.TearDown();
    }

    private bool Has(Modes one) => mode?.HasFlag(one) == true;

    private bool CheckNotInfiniteLoop(View root)
    {
        if (Has(Modes.SkipLoopCheck) || root != target) return true;
        Logging.LogError($"Infinite loop at {root} -> {dataPath} -> {target}", target, Logging.DefaultMVCPrefix);
        return false;
    }
}

/// <summary>All that a view hands on, in order.</summary>
public sealed class ViewChains
{
    public List<ViewChain> chains = [];

    public void ChainsSetup(View root)
    {
        for (int i = 0; i < chains.Count; i++) chains[i].ChainSetup(root);
    }

    public void ChainsTearDown(View root)
    {
        for (int i = 0; i < chains.Count; i++) chains[i].ChainTearDown(root);
    }

    /// <summary>Hands on anew what depends on one of these changes.</summary>
    public void RefreshOnFlag(View root, int flag)
    {
        for (int i = 0; i < chains.Count; i++)
        {
            if ((chains[i].refreshFlag & flag) is null or 0) continue;
            chains[i].ChainTearDown(root);
            chains[i].ChainSetup(root);
        }
    }
}
