/// <summary>Knows whether this version of the game is too old. Nobody sells newer ones yet, so it never is.</summary>
public static class ForceUpdaterHelper
{
    /// <param name="onAnswer">True if the player must get a newer one.</param>
    public static void Validate(Action<bool> onAnswer) => onAnswer(false);
}
