using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <param name="disposeCallback">Ends what was made for this amount.</param>
public sealed class ResourceAmountUI(IString displayAmount, ResourceAmountUIView viewPrefab, IBool isValidAmount, Action? disposeCallback)
    : IResourceAmountUI
{
    private CallbackList<IResourceAmountUI>? _onIconChanged;

    public event Action<IResourceAmountUI>? OnIconChanged
    {
        add => _onIconChanged += value;
        remove => _onIconChanged -= value;
    }

    public Sheet? TMP_Icon { get; private set; }

    public Sprite? Sprite_Icon { get; private set; }

    public IString DisplayAmount => displayAmount;

    public IBool IsValidAmount => isValidAmount;

    public IPresenter GetPresenter() => new DynamicPresenterWithView(viewPrefab);

    public void Dispose() => disposeCallback?.Invoke();
}
