namespace Brackwen.Updating;

public enum UpdateType
{
    Normal = 0,
    Late = 1,
    Fixed = 2,
}
