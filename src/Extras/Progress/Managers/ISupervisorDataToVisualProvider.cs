/// <summary>
/// Lets a caller hand a supervisor to whatever implements it.
/// </summary>
public interface ISupervisorDataToVisualProvider
{
    void ProvideData(Supervisor supervisor);
}
