using Engine;

namespace Varrow;

/// <summary>Gives a member of several things the value that it has in one.</summary>
public sealed class DataMatcher : SceneComponent
{
    public DataBinder.Member? src;
    public List<EngineObject> dsts = [];

    public void MatchAll()
    {
        if (src is not { IsValid: true }) return;
        object? value = src.GetValue();
        foreach (EngineObject target in dsts)
        {
            if (!target.Exists()) continue;
            Logger.Log<DataMatcher>("{0}.{1} => {2}.{1}", src.Target, src.Name, target);
            new DataBinder.Member(target, src.Name).SetValue(value);
        }
    }
}
