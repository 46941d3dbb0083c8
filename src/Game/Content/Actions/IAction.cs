/// <summary>Something that the player has done, told to whoever counts it.</summary>
public interface IAction;
