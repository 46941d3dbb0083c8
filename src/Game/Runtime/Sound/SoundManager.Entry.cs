using Engine;
using KZRA.Supports.AssetSupply;
using Varrow.Scripts.SoundManager;

public sealed partial class SoundManager
{
    /// <summary>A sound of the supply under its key. It is fetched when it is first asked for.</summary>
    public sealed class Entry
    {
        public SupplySelector<SoundClip> audioClipSelector = new();
        public AudioClipLocatorEnum audioClipLocatorEnum;

        private SoundClip? _audioClip;
        private Action<SoundClip?>? _onSupply;
        private bool _isLoading;

        /// <summary>Null while it is on its way. After a failure the next one who asks tries again.</summary>
        internal SoundClip? Get()
        {
            if (_audioClip != null || _isLoading) return _audioClip;
            _isLoading = true;
            audioClipSelector.SupplyAsync(true, _onSupply ??= OnSupply);
            return _audioClip;
        }

        internal void Unload()
        {
            if (_isLoading) audioClipSelector.WithdrawFromSupplyAsync(_onSupply!);
            (_audioClip, _isLoading) = (null, false);
        }

        private void OnSupply(SoundClip? clip) => (_audioClip, _isLoading) = (clip, false);
    }
}
