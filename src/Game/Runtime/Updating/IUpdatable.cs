namespace Brackwen.Updating;

public interface IUpdatable
{
    /// <param name="currentFrameDelta">The seconds of this frame alone.</param>
    /// <param name="count">How many intervals have passed since the last call: at least 1.</param>
    /// <param name="timeUsed">The seconds that these intervals cover.</param>
    /// <param name="frameUsed">The frames that they cover.</param>
    void Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed);
}
