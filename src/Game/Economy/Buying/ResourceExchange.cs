using Brackwen.ContextScopeFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.ResourceConvertFeature;

/// <summary>What resources are worth in others.</summary>
public interface IResourceConverter;

[DeclaredOnly]
public sealed class ResourceConverterConfigSO : AuthoredAsset
{
    public IResourceConverter? CreateConverter(IContentFunctioningContext context) => null;
}

/// <summary>Offers to buy what is missing.</summary>
[DeclaredOnly]
public sealed class ResourceExchangePopupOpener(
    IContentFunctioningContext context, IResourceConverter? resourceConverter, IContextScopesProvider contextScopesProvider)
{
    public void OpenResourceExchangePopup(
        IReadOnlyList<IResourceAmount> resourceAmounts, IString? desc, ResourceExchangeGetButtonData? getButtonData,
        Action<IReadOnlyList<IResourceAmount>>? onSuccess) => _ = (context, resourceConverter, contextScopesProvider);
}

public interface IResourceExchangeGetButtonClickHandler
{
    void HandleClick();
}

/// <summary>A button that leads to where the resource can be earned.</summary>
public sealed record ResourceExchangeGetButtonData(bool ShouldShow, IResourceExchangeGetButtonClickHandler ClickHandler);
