using Brackwen;
using Varrow.Idle;

namespace GameFrameworkV1;

public interface IGameContent
{
    IGameDomain GameDomain { get; }
    IGameServices GameServices { get; }
    Universe Universe { get; }
    World World { get; }
}
