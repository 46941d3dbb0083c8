namespace GameFrameworkV1;

public interface IContent
{
    IContentFunctioningContext Context { get; }
    void BindContext(IContentFunctioningContext functioningContext);
}
