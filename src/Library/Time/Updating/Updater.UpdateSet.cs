using Engine;

namespace OstrelExtra;

public sealed partial class Updater
{
    /// <summary>
    /// The members of one kind and time. Who comes during a pass is called from the next one on; who leaves is not called again.
    /// </summary>
    private sealed class UpdateSet(UpdateType updateType, bool realtime)
    {
        private readonly HashSet<IUpdatee> _updatees = [], _queuedAdds = [], _queuedRemoves = [];
        private bool _isUpdating;

        public bool Serves(UpdateType types, bool inRealtime) => realtime == inRealtime && types.Contains(updateType);

        public void Add(IUpdatee u)
        {
            _queuedRemoves.Remove(u);
            (_isUpdating ? _queuedAdds : _updatees).Add(u);
        }

        public void Remove(IUpdatee u)
        {
            _queuedAdds.Remove(u);
            if (_isUpdating) _queuedRemoves.Add(u);
            else _updatees.Remove(u);
        }

        public bool Contains(IUpdatee u) => (_updatees.Contains(u) || _queuedAdds.Contains(u)) && !_queuedRemoves.Contains(u);

        public void Update(float dt)
        {
            _isUpdating = true;
            foreach (IUpdatee updatee in _updatees)
                if (!_queuedRemoves.Contains(updatee))
                    Guard.Call(updatee, (dt, updateType, realtime), static (u, with) => u.DoUpdate(with.dt, with.updateType, with.realtime));
            _isUpdating = false;
            UpdateQueued();
        }

        private void UpdateQueued()
        {
            foreach (IUpdatee updatee in _queuedAdds) _updatees.Add(updatee);
            _queuedAdds.Clear();
            foreach (IUpdatee updatee in _queuedRemoves) _updatees.Remove(updatee);
            _queuedRemoves.Clear();
        }
    }
}
