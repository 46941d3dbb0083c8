namespace OrderFever;

public sealed class X4OrderCoinCSO : PowerUp_2024.PowerUpCSO;
