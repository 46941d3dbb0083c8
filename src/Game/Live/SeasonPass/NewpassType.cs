/// <summary>What a season pass is about. Saves hold the numbers.</summary>
public enum NewpassType
{
    Normal = 0,
    Lunar = 1,
    Valentine = 10,
    Easter = 20,
}
