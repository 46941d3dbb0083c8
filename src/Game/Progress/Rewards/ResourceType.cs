/// <summary>What the workshop builds with. The numbers stand in save files.</summary>
public enum ResourceType
{
    /// <summary>Sawn wood.</summary>
    Brackwen = 1,
    Nail = 2,
    Paint = 3,
    Glass = 10,
}
