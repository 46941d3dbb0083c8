namespace Brackwen;

/// <summary>A content that does something once the player has arrived in the game, or has come back as someone else.</summary>
public interface IGameStartUpReceiver
{
    void OnStartUpFinishOrChangeUserFinish();
}
