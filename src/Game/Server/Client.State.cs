namespace Varrow.Server;

public static partial class Client
{
    /// <summary>Steps of the client's longer operations.</summary>
    [Flags]
    public enum Flag
    {
        None = 0,
        Begin = 1,
        Handshake = 2,
        SignIn = 4,
        Download = 8,
        Upload = 16,
        Progress = 32,
        PostSignIn = 64,
        Bootstrap = Begin | Handshake | SignIn | Download | PostSignIn,
        ChangeProvider = Begin | SignIn | Download | Upload | Progress | PostSignIn,
    }

    /// <summary>How far an operation has come. One that failed goes on from there the next time.</summary>
    public sealed class State
    {
        private Flag _cache;

        public event Action? OnFlagChanged;

        /// <summary>What the client is doing; none while nothing runs.</summary>
        public Flag Current { get; private set; }

        public bool Empty => Current == Flag.None;

        public bool Loaded(Flag flag) => (Current & flag) != 0;

        public void Begin() => Set(_cache == Flag.None ? Flag.Begin : _cache);

        public void Update(Flag flag) => Set(Current | flag);

        /// <summary>Ends the operation because it has failed.</summary>
        public void ClearCurrent()
        {
            Current = Flag.None;
            OnFlagChanged?.Invoke();
        }

        /// <summary>Ends the operation because it is complete.</summary>
        public void Clear() => Set(Flag.None);

        private void Set(Flag flags)
        {
            Current = _cache = flags;
            OnFlagChanged?.Invoke();
        }
    }
}
