namespace Varrow;

public interface IGameSettings
{
    double Gold { get; set; }
    double Diamond { get; set; }
    int Level { get; set; }
    double XP { get; set; }
    long Taps { get; set; }
}
