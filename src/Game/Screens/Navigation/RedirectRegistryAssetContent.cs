using Engine;
using GameFrameworkV1;

namespace KZRA.Supports.Redirecting;

/// <summary>Has the one registry of the game, and tells it all the ways there are.</summary>
public sealed class RedirectRegistryAssetContent : AssetContentSaveless
{
    /// <summary>Null until the contents are awake.</summary>
    [field: RunState] public static RedirectRegistryAssetContent? Instance { get; set; }

    public RedirectRegistry? Registry { get; private set; }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (Instance != null)
        {
            Logger.Error<RedirectRegistryAssetContent>("Another RedirectRegistryAssetContent already exist, please remove this ({0})", this);
            return;
        }
        Instance = this;
        Registry = new();
        InitBuilders(Registry);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        Registry?.Dispose();
        Registry = null;
        if (Instance == this) Instance = null;
    }

    private static void InitBuilders(RedirectRegistry registry)
    {
        registry.RegisterBuilder(new RedirectBuilder_OpenPopup());
        registry.RegisterBuilder(new RedirectBuilder_OpenPopupAndSwitchTab());
        registry.RegisterBuilder(new RedirectBuilder_OpenPopupAndSwitchTabAndScroll());
        registry.RegisterBuilder(new RedirectBuilder_HireWorkersMission());
        registry.RegisterBuilder(new RedirectBuilder_OpenSheet());
        registry.RegisterBuilder(new RedirectBuilder_Supervisor());
        registry.RegisterBuilder(new Shop.RedirectBuilder_ToShopSection());
    }
}

public static class Redirecting
{
    extension(RedirectRegistry)
    {
        /// <summary>Leads the player there, if somebody plays and the game knows the way.</summary>
        public static void Lead(IRedirectTarget? target) => RedirectRegistryAssetContent.Instance?.Registry?.Request(target);
    }
}
