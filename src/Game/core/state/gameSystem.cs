/// <summary>The game's core: one object, its parts spread over the folders by topic. Most methods take the work record first.</summary>
public partial class gameSystem
{
}
