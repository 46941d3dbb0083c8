using Engine;
using OstrelExtra.UI;

namespace KZRA.Supports.Redirecting;

/// <summary>Offers a handler for as long as it is enabled.</summary>
public abstract class ARedirectHandlerMono_Basic : SceneComponent
{
    private readonly HandlerPlace _place = new();

    protected virtual bool IsRegisterConditionMet() => true;

    protected abstract IRedirectHandler CreateHandler();

    protected override void OnEnabled() => _place.Open(CreateHandler(), IsRegisterConditionMet());

    protected override void OnDisabled() => _place.Close();
}

/// <summary>Where one handler is registered while it is there.</summary>
internal sealed class HandlerPlace
{
    private IRedirectHandler? _handler;

    public void Open(IRedirectHandler? handler, bool register)
    {
        Close();
        _handler = handler;
        if (handler != null && register) RedirectRegistryAssetContent.Instance?.Registry?.RegisterHandler(handler);
    }

    public void Close()
    {
        if (_handler == null) return;
        RedirectRegistryAssetContent.Instance?.Registry?.UnregisterHandler(_handler);
        (_handler as IDisposable)?.Dispose();
        _handler = null;
    }
}

public sealed class RedirectHandlerMono_ClosePopup : ARedirectHandlerMono_Basic
{
    protected override IRedirectHandler CreateHandler() => new RedirectHandler_ClosePopup();
}

public sealed class RedirectHandlerMono_OpenPopup : ARedirectHandlerMono_Basic
{
    protected override IRedirectHandler CreateHandler() => new RedirectHandler_OpenPopup();
}

public sealed class RedirectHandlerMono_OpenSheet : ARedirectHandlerMono_Basic
{
    protected override IRedirectHandler CreateHandler() => new RedirectHandler_OpenSheet();
}

public sealed class RedirectHandlerMono_SwitchTab : ARedirectHandlerMono_Basic
{
    public UITabGroup? tabGroup;

    protected override IRedirectHandler CreateHandler()
    {
        if (!tabGroup.Exists()) Logger.Error<RedirectHandlerMono_SwitchTab>("UITabGroup unassign, please check ({0})", Name);
        return new RedirectHandler_SwitchTab(tabGroup.OrNull());
    }
}
