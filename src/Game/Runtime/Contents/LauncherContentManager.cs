using GameFrameworkV1;

namespace Brackwen;

/// <summary>Runs the contents that are needed before there is a world.</summary>
public sealed class LauncherContentManager : AbstractContentManager
{
    protected override string Label => "Launcher";

    public Task InitializeAsync(IDomain domain, IServices services)
    {
        LauncherContentFunctioningContext context = new(domain, services);
        return Initialize(_ => context);
    }
}
