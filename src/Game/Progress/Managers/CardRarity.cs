public enum CardRarity
{
    Rare = 0,
    Epic = 1,
    Legend = 2,
}
