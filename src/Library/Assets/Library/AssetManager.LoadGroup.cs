/*
 * Loads several asset groups as one and reports when all have answered or are loaded. Callbacks of
 * overlapping calls gather in _onComplete and run together.
 */
namespace Qxv.AssetManager;

public sealed partial class AssetManager
{
    /// <summary>Groups that a place in the game needs together.</summary>
    public sealed class LoadGroup
    {
        /// <summary>What code and worlds call it; one of <see cref="Tags"/>.</summary>
        public string tag = "";
        public List<AssetGroup> groups = [];

        private Action? _onComplete;
        private int _unanswered;

        public bool Loaded => groups.TrueForAll(group => group.Loaded);

        /// <param name="onComplete">Called with or without success.</param>
        public void Load(Action? onComplete)
        {
            Logger.Log<LoadGroup>("Load: " + tag);
            _onComplete += onComplete;
            if (groups.Count == 0) Complete();
            // Counted before the loop, since a group may answer inside its own Load: with two
            // groups, the first answer must leave 1, not 0.
            _unanswered += groups.Count;
            foreach (AssetGroup group in groups) group.Load(CountAnswer);
        }

        public void Release()
        {
            Logger.Log<LoadGroup>("Release: " + tag);
            foreach (AssetGroup group in groups) group.Release();
        }

        private void CountAnswer(AssetGroup group)
        {
            _unanswered--;
            if (_unanswered == 0 || Loaded) Complete();
        }

        private void Complete()
        {
            // Emptied before the call, so that a callback can call Load again and a later answer
            // finds nothing left to run.
            Action? onComplete = _onComplete;
            _onComplete = null;
            onComplete?.Invoke();
        }
    }
}
