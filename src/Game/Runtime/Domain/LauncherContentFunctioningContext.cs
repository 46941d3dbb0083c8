/*
 * Hands the launcher's contents their domain and services, without universe or world.
 */
using GameFrameworkV1;

namespace Brackwen;

public sealed class LauncherContentFunctioningContext(IDomain domain, IServices services) : IContentFunctioningContext
{
    public IDomain Domain => domain;
    public IServices Services => services;
}
