using Brackwen;
using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>Checks that every currency of a world stands in its place: a forgotten one would only look like no money.</summary>
public sealed class CurrenciesAreComplete : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is CurrencyResourceSelfAmount own && own.currency.ToCurrency() != Currency.None)
                content.Complain(thing, $"worlds hold {own.currency}: that takes a <CurrencyResourceFromWorld>");
            if (thing.Thing is not WorldContentReferencing world) continue;
            foreach (CurrencyResourceFromWorld held in world.currencies.OfType<CurrencyResourceFromWorld>())
                if (Currencies.Of(held.currency)?.Field?.Invoke(world) != held)
                    content.Complain(thing,
                        $"{held.Name} is among the currencies, but not in the field of its own that Currencies.cs names for {held.currency}");
        }
    }
}
