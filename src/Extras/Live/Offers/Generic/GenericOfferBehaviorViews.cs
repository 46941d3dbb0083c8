using Engine;
using KZRA.Core.MVC;

namespace GenericOffers;

/// <summary>Gives each of its views the behaviour that it is made for.</summary>
public abstract class BehaviorAutoBindView<T> : View<T> where T : AuthoredAsset
{
    public List<IView> behaviorViews = [];

    protected abstract IReadOnlyList<object> GetBehaviors(T data);

    protected override void Follow(T data)
    {
        foreach (IView view in behaviorViews)
        {
            Type wanted = view.GetType().GetInterfaces()
                .First(static type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IView<>)).GenericTypeArguments[0];
            IReadOnlyList<object> behaviors = GetBehaviors(data);
            if ((behaviors.FirstOrDefault(behavior => behavior.GetType() == wanted) ?? behaviors.FirstOrDefault(wanted.IsInstanceOfType)) is not { } found)
            {
                Log.Error($"No behavior data found for {view}", this);
                continue;
            }
            view.SetupGeneric(found);
            EndWith(view.TearDown);
        }
    }
}

public sealed class IGenericOfferView_BehaviorAutoBind : BehaviorAutoBindView<GenericOffer>
{
    protected override IReadOnlyList<object> GetBehaviors(GenericOffer data) => data.Behaviors;
}

public sealed class GenericOfferGroupView_AutoBindBehaviors : BehaviorAutoBindView<GenericOfferGroup>
{
    protected override IReadOnlyList<object> GetBehaviors(GenericOfferGroup data) => data.Behaviors;
}

/// <summary>Whether an offer is there, and what is to happen when it comes and goes.</summary>
public sealed class IGenericOfferBehavior_Active_View : View<IGenericOfferBehavior_Active>
{
    public DesignerEvent? TriggerOnOfferActivated, TriggerOnOfferDeactivated;

    public bool IsOfferActive => Data is { IsActive: true };

    protected override void Follow(IGenericOfferBehavior_Active data)
    {
        Listen(data.OnActivated, () => Tell(TriggerOnOfferActivated));
        Listen(data.OnDeactivated, () => Tell(TriggerOnOfferDeactivated));
    }

    private void Tell(DesignerEvent? news)
    {
        news?.Invoke();
        TriggerChangedAll();
    }
}

/// <summary>Sits where the player sees the offer once more.</summary>
public sealed class GenericOfferBehavior_LastChanceView : View<GenericOfferBehavior_LastChance>
{
    /// <summary>The last chance is over when the view goes.</summary>
    public bool shouldDeactivateOnLastChance;

    public bool IsLastChance => Data is { IsLastChance.Value: true };

    protected override void Follow(GenericOfferBehavior_LastChance data)
    {
        Listen(data.IsLastChance, TriggerChangedAll);
        EndWith(() =>
        {
            if (shouldDeactivateOnLastChance) data.End();
        });
    }
}
