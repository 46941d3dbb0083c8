namespace Brackwen;

public interface ISaveLoadService
{
    void RequestSave(SaveRequestSource source);
}
