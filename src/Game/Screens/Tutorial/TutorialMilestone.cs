public enum TutorialMilestone
{
    None = 0,
    EarlyGameTuts = 10,
    VillageInit = 100,
}
