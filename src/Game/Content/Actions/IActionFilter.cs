public interface IActionFilter
{
    bool AcceptAction(IAction action);
}
