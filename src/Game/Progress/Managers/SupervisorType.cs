public enum SupervisorType
{
    Production = 0,
    Sales = 1,
    Storage = 2,
    Vehicle = 3,
    Legendary = 4,
    Construction = 5,
    Village = 6,
}
