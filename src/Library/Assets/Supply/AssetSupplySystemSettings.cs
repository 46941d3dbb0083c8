namespace KZRA.Supports.AssetSupply;

public static class AssetSupplySystemSettings
{
    /// <summary>Milliseconds that every load waits first: shows how screens look before their pictures are there.</summary>
    public static int LoadAddressablesDelay { get; private set; }

    /// <summary>Sets the delay until it is disposed.</summary>
    public readonly struct LoadAddressablesDelayScope : IDisposable
    {
        private readonly int _before;

        public LoadAddressablesDelayScope(int delay) => (_before, LoadAddressablesDelay) = (LoadAddressablesDelay, delay);

        public void Dispose() => LoadAddressablesDelay = _before;
    }
}
