using Engine;

namespace SupervisorV2;

[DeclaredOnly]
public sealed class SupervisorMetaModule
{
    public SupervisorType SupervisorType => SupervisorType.Production;

    public CardRarity CardType => CardRarity.Rare;
}
