using KZRA.Core.CallbackLists;

namespace GenericOffers;

/// <summary>The offer has no end, and whatever keeps others from beginning doesn't concern it.</summary>
public sealed class GenericOfferBehavior_AlwaysActive : GenericOfferBehavior, IGenericOfferBehavior_Active
{
    public CallbackList<IGenericOfferBehavior_Active> OnActivating { get; } = new();
    public CallbackList<IGenericOfferBehavior_Active> OnActivated { get; } = new();
    public CallbackList<IGenericOfferBehavior_Active> OnDeactivating { get; } = new();
    public CallbackList<IGenericOfferBehavior_Active> OnDeactivated { get; } = new();

    public bool IsActive => true;

    public string ActivationId => "";

    public void TryActivate() { }

    public void TryDeactivate() { }
}
