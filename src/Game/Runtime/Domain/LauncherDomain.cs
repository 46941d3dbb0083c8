using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>What the launcher's contents share. Nothing there is computed from something else.</summary>
public sealed class LauncherDomain : AuthoredAsset, IDomain
{
    event Action IDomain.OnDomainRefresh { add { } remove { } }
}

public sealed class LauncherContentFunctioningContext(IDomain domain, IServices services) : IContentFunctioningContext
{
    public IDomain Domain => domain;
    public IServices Services => services;
}
