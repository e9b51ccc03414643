using Valtena.Engine;

public partial class HeatFog : Component; // later: air that shimmers
