/// <summary>The party that vouches for the player.</summary>
public enum AuthProvider
{
    Anonymous = 0,
    Facebook = 1,
    Google = 2,
    GooglePlay = 3,
    Apple = 4,
    GameCenter = 5,
    Device = 6,
    EmailTest = 7,
}
