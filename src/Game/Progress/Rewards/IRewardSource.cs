/// <summary>Marks what rewards come from.</summary>
public interface IRewardSource;
