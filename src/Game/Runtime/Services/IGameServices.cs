/*
 * Offers the scene's services as interfaces, except GameplayService, which is handed out as its
 * class.
 */
using Brackwen.Updating;
using GameFrameworkV1;

namespace Brackwen;

public interface IGameServices : IServices
{
    IBroadcastService BroadcastService { get; }
    IUpdateService UpdateService { get; }
    GameplayService GameplayService { get; }
    ISaveLoadService SaveLoadService { get; }
}
