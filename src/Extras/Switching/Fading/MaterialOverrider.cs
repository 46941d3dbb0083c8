using Engine;
using KZRA.Core.CallbackLists;

namespace KZRA.Core;

/// <summary>The looks that can be laid over parts of the interface.</summary>
[Flags]
public enum MaterialOverrideChannels { Grayscale = 1, Placeholder = 2 }

/// <summary>Switches the other look of all graphics below it that listen to one of its channels.</summary>
public sealed class MaterialOverrider : SceneComponent
{
    public MaterialOverrideChannels channels;

    private CallbackList<MaterialOverrider>? _onChangedCallbacks;
    private bool _override;

    public event Action<MaterialOverrider> OnChanged { add => _onChangedCallbacks += value; remove => _onChangedCallbacks -= value; }

    public bool Override
    {
        get => _override;
        set
        {
            if (IsDestroyed || _override == value) return;
            _override = value;
            _onChangedCallbacks?.Invoke(this);
        }
    }

    public bool DontOverride { get => !Override; set => Override = !value; }

    public bool OverlapChannels(MaterialOverrideChannels cs) => (channels & cs) != 0;

    protected override void OnStarted()
    {
        foreach (IMaterialOverriding listener in Object.GetAllInChildren<IMaterialOverriding>(includeInactive: true))
            listener.RequestRefreshAll();
    }

    protected override void OnDestroyed() => Override = false;
}
