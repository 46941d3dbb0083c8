namespace GameFrameworkV1;

public interface IServices;
